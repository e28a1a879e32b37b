/*
 * Has the AI choose its next skill, then ends the run unsuccessfully.
 */
#include "battle/actors/monsters/processors/roaming/SelectSkillBTProcessor.h"

#include "battle/actors/monsters/MonsterAI.h"

namespace Tarnwick::BTProcessor {

void SelectSkillBTProcessor::OnStart()
{
    m_ai.SelectNextSkill();
    EndAction(false);
}

}
